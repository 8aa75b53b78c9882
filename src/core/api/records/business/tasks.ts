/**
 * Types team tasks with their assignees, attachments and project. A task can repeat its project's
 * name and colour next to the id, so it can be drawn without looking the project up.
 */
export interface TaskAssignee {
  memberId: number;
  name: string;
  isLead: boolean;
}

export interface TaskAttachment {
  id: number;
  /** A path on the service's origin. */
  url: string;
  mimetype: string;
  original_name: string;
  size_bytes: number;
}

export interface TeamTask {
  id: number;
  title: string;
  /** "todo", "in_progress", "review" or "done". */
  status: string;
  priority: string;
  due_date?: string | null;
  project_id?: number | null;
  project_name?: string | null;
  project_color?: string | null;
  assignees?: TaskAssignee[];
  attachments?: TaskAttachment[];
}

export interface TaskProject {
  id: number;
  name: string;
  color: string;
}
